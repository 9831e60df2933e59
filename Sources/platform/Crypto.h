#pragma once

// libcrypto, looked for when the first thing is sealed or checked. Linked to the program, it would take 1.4 MB of every
// start.

#include "platform/Library.h"

#include <openssl/evp.h>
#include <openssl/rand.h>

void* functionOfCrypto(const char* name);

#define CRYPTO(FUNCTION) FUNCTION_BY(functionOfCrypto, FUNCTION)

// What we call. One that isn't here is missed when the program is linked.
#define EVP_aes_256_gcm CRYPTO(EVP_aes_256_gcm)
#define EVP_CIPHER_CTX_ctrl CRYPTO(EVP_CIPHER_CTX_ctrl)
#define EVP_CIPHER_CTX_free CRYPTO(EVP_CIPHER_CTX_free)
#define EVP_CIPHER_CTX_new CRYPTO(EVP_CIPHER_CTX_new)
#define EVP_CipherFinal_ex CRYPTO(EVP_CipherFinal_ex)
#define EVP_CipherInit_ex CRYPTO(EVP_CipherInit_ex)
#define EVP_CipherUpdate CRYPTO(EVP_CipherUpdate)
#define EVP_Digest CRYPTO(EVP_Digest)
#define EVP_DigestVerify CRYPTO(EVP_DigestVerify)
#define EVP_DigestVerifyInit CRYPTO(EVP_DigestVerifyInit)
#define EVP_MD_CTX_free CRYPTO(EVP_MD_CTX_free)
#define EVP_MD_CTX_new CRYPTO(EVP_MD_CTX_new)
#define EVP_PKEY_free CRYPTO(EVP_PKEY_free)
#define EVP_PKEY_new_raw_public_key CRYPTO(EVP_PKEY_new_raw_public_key)
#define EVP_sha256 CRYPTO(EVP_sha256)
#define RAND_bytes CRYPTO(RAND_bytes)
#define RAND_priv_bytes CRYPTO(RAND_priv_bytes)
