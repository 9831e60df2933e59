/*
 * Redirects calls of libav functions to addresses that `functionOfLibav` looks up while the
 * program runs. The headers still give types and declarations; each macro below only replaces a
 * function's name. They have to stand after the includes, or they would rewrite the declarations
 * themselves.
 */
#pragma once

// libav and its kin, looked for when the first piece of media is opened. Linked to the program, they would bring 130
// libraries to every start, which takes as long as all else until the window appears.

#include "platform/Library.h"

extern "C" {
#include <libavcodec/avcodec.h>
#include <libavformat/avformat.h>
#include <libavutil/display.h>
#include <libswresample/swresample.h>
#include <libswscale/swscale.h>
}

// Loads the libraries at its first call and searches them in order. It never returns null: a
// missing name ends the program through qFatal.
void* functionOfLibav(const char* name);

// A macro's own name isn't expanded again within its expansion, so the function's plain name gets
// through to here.
#define LIBAV(FUNCTION) FUNCTION_BY(functionOfLibav, FUNCTION)

// What we call. One that isn't here is missed when the program is linked.
#define avcodec_alloc_context3 LIBAV(avcodec_alloc_context3)
// Having no parameters, these replace the name wherever it stands, also without a call, so nothing
// of our own may bear one of these names.
#define avcodec_find_decoder LIBAV(avcodec_find_decoder)
#define avcodec_find_encoder LIBAV(avcodec_find_encoder)
#define avcodec_free_context LIBAV(avcodec_free_context)
#define avcodec_open2 LIBAV(avcodec_open2)
#define avcodec_parameters_from_context LIBAV(avcodec_parameters_from_context)
#define avcodec_parameters_to_context LIBAV(avcodec_parameters_to_context)
#define avcodec_receive_frame LIBAV(avcodec_receive_frame)
#define avcodec_receive_packet LIBAV(avcodec_receive_packet)
#define avcodec_send_frame LIBAV(avcodec_send_frame)
#define avcodec_send_packet LIBAV(avcodec_send_packet)
#define avformat_alloc_context LIBAV(avformat_alloc_context)
#define avformat_alloc_output_context2 LIBAV(avformat_alloc_output_context2)
#define avformat_close_input LIBAV(avformat_close_input)
#define avformat_find_stream_info LIBAV(avformat_find_stream_info)
#define avformat_free_context LIBAV(avformat_free_context)
#define avformat_new_stream LIBAV(avformat_new_stream)
#define avformat_open_input LIBAV(avformat_open_input)
#define avformat_seek_file LIBAV(avformat_seek_file)
#define avformat_write_header LIBAV(avformat_write_header)
#define avio_alloc_context LIBAV(avio_alloc_context)
#define avio_closep LIBAV(avio_closep)
#define avio_context_free LIBAV(avio_context_free)
#define avio_open LIBAV(avio_open)
#define avio_seek LIBAV(avio_seek)
#define av_channel_layout_copy LIBAV(av_channel_layout_copy)
#define av_dict_free LIBAV(av_dict_free)
#define av_dict_get LIBAV(av_dict_get)
#define av_dict_parse_string LIBAV(av_dict_parse_string)
#define av_dict_set_int LIBAV(av_dict_set_int)
#define av_display_rotation_get LIBAV(av_display_rotation_get)
#define av_frame_alloc LIBAV(av_frame_alloc)
#define av_frame_free LIBAV(av_frame_free)
#define av_frame_get_buffer LIBAV(av_frame_get_buffer)
#define av_frame_unref LIBAV(av_frame_unref)
#define av_freep LIBAV(av_freep)
#define av_interleaved_write_frame LIBAV(av_interleaved_write_frame)
#define av_log_set_level LIBAV(av_log_set_level)
// The buffer of an AVIOContext has to come from here, as libav may free or replace it.
#define av_malloc LIBAV(av_malloc)
#define av_packet_alloc LIBAV(av_packet_alloc)
#define av_packet_free LIBAV(av_packet_free)
#define av_packet_rescale_ts LIBAV(av_packet_rescale_ts)
// Used from libavcodec 61 on, where `av_stream_get_side_data` serves before. An unused macro asks
// for nothing, so either may be absent from the library.
#define av_packet_side_data_get LIBAV(av_packet_side_data_get)
#define av_packet_side_data_new LIBAV(av_packet_side_data_new)
#define av_packet_unref LIBAV(av_packet_unref)
#define av_read_frame LIBAV(av_read_frame)
// For strings that libav frees itself, such as a context's format whitelist.
#define av_strdup LIBAV(av_strdup)
#define av_stream_get_side_data LIBAV(av_stream_get_side_data)
#define av_stream_new_side_data LIBAV(av_stream_new_side_data)
#define av_write_trailer LIBAV(av_write_trailer)
// libswresample isn't loaded by name; it comes along with what libavformat needs.
#define swr_alloc_set_opts2 LIBAV(swr_alloc_set_opts2)
#define swr_convert LIBAV(swr_convert)
#define swr_free LIBAV(swr_free)
#define swr_get_out_samples LIBAV(swr_get_out_samples)
#define swr_init LIBAV(swr_init)
#define swr_set_matrix LIBAV(swr_set_matrix)
// These are why libswscale is loaded too: libavformat doesn't need it and so doesn't bring it.
#define sws_freeContext LIBAV(sws_freeContext)
#define sws_getCachedContext LIBAV(sws_getCachedContext)
#define sws_getCoefficients LIBAV(sws_getCoefficients)
#define sws_scale LIBAV(sws_scale)
#define sws_setColorspaceDetails LIBAV(sws_setColorspaceDetails)
